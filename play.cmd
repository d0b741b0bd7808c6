@echo off
rem Starts the game. Builds it first if something has changed.
setlocal
cd /d "%~dp0"
if "%~1"=="--help" (type tools\play.txt & exit /b)
where dotnet >nul 2>nul || (echo Zoqa is built with the .NET 10 SDK, which is not on this machine: see the README. & goto failed)

set changed=
call :mirror /l
if not exist out\windows\Zoqa.dll set changed=yes
rem The content may have been built in another way since the last start.
fc /b out\content\ABFiles.txt out\made-of\ABFiles.txt >nul 2>nul || set changed=yes

if defined changed (
    if exist out\windows (echo Something has changed: building it.) else echo Building the game. The first time that takes some minutes, later it opens at once.
    if exist out\made-of\ABFiles.txt del out\made-of\ABFiles.txt
    call :mirror
    dotnet build tools/Content -c Release --nologo -v quiet || goto failed
    dotnet tools/Content/bin/Release/net10.0/Zoqa.Content.dll || goto failed
    dotnet publish src/Desktop -c Release -o out/windows --nologo -v quiet || goto failed
    copy /b out\content\ABFiles.txt out\made-of\ABFiles.txt >nul
)
dotnet out/windows/Zoqa.dll %* || goto failed
exit /b

rem out\made-of contains copies of the sources of the last build. This updates them, and sets "changed" if they differ.
rem With /l, robocopy only compares: it returns 0 if nothing has changed.
:mirror
for %%d in (src content tools\Content) do (
    robocopy %%d out\made-of\%%d /mir /xd bin obj /r:1 /w:1 %1 >nul
    if errorlevel 1 set changed=yes
)
robocopy . out\made-of\root Directory.*.props /r:1 /w:1 %1 >nul
if errorlevel 1 set changed=yes
exit /b

:failed
rem After a double click, the window would close before the player can read the error.
echo %cmdcmdline% | find /i "%~nx0" >nul && pause
exit /b 1
