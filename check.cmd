@echo off
rem Builds everything and runs all tests. Needs no display.
setlocal
cd /d "%~dp0"
where dotnet >nul 2>nul || (echo Zoqa is built with the .NET 10 SDK, which is not on this machine: see the README. & exit /b 1)
dotnet build Zoqa.slnx --nologo -v quiet || exit /b 1
dotnet tools/Content/bin/Debug/net10.0/Zoqa.Content.dll || exit /b 1
dotnet test Zoqa.slnx --no-build --nologo %*
