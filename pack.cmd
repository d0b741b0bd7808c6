@echo off
rem Packs the game into a folder and an archive that run without anything else installed.
setlocal
cd /d "%~dp0"
where dotnet >nul 2>nul || (echo Zoqa is built with the .NET 10 SDK, which is not on this machine: see the README. & exit /b 1)
dotnet run --project tools/Pack -- %*
