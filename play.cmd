@echo off
rem Builds what is missing and opens the game's window.
setlocal
cd /d "%~dp0"
where dotnet >nul 2>nul || (echo Zoqa is built with the .NET 10 SDK, which is not on this machine: see the README. & exit /b 1)
dotnet build tools/Content -c Release --nologo -v quiet || exit /b 1
dotnet tools/Content/bin/Release/net10.0/Zoqa.Content.dll || exit /b 1
dotnet publish src/Desktop -c Release -o out/game --nologo -v quiet || exit /b 1
dotnet out/game/Zoqa.dll %*
