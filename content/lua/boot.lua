-- The first script. It runs before everything else of the client; README.md says what scripts can do.
print "脚本已就绪"
