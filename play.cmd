@echo off
rem Starts the game. Builds it first if something has changed.
setlocal
cd /d "%~dp0"
if "%~1"=="--help" (type tools\play.txt & exit /b)
where dotnet >nul 2>nul || (echo Zoqa is built with the .NET 10 SDK, which is not on this machine: see the README. & goto failed)

if not exist out mkdir out

:start
set changed=
call :mirror /l
if not exist out\windows\Zoqa.dll set changed=yes
rem The content may have been built in another way since the last start.
fc /b out\content\ABFiles.txt out\made-of\ABFiles.txt >nul 2>nul || set changed=yes

if defined changed (
    rem Two builds at once would disturb each other. While one has this file open, Windows lets nobody else write to it.
    2>nul ((call ) 9>out\play.lock) || (
        if not defined waits echo The game is being built already: waiting for that.
        set waits=yes
        ping -n 2 127.0.0.1 >nul
        goto start
    )
    call :build 9>out\play.lock || goto failed
)
dotnet out/windows/Zoqa.dll %* || goto failed
exit /b

:build
if exist out\windows (echo Something has changed: building it.) else echo Building the game. The first time takes some minutes, later it opens at once.
if exist out\made-of\ABFiles.txt del out\made-of\ABFiles.txt
call :mirror
echo 1 of 2: pictures, sounds and texts
dotnet run --project tools/Content -c Release -v quiet || exit /b 1
echo 2 of 2: the program
rem The option -o would fail if the path of this folder contained a comma.
dotnet publish src/Desktop -c Release -p:PublishDir=../../out/windows/ --nologo -v quiet || exit /b 1
copy /b out\content\ABFiles.txt out\made-of\ABFiles.txt >nul
exit /b 0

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
