const parent = process.ppid;

/**
 * Ends a process that this one has started when this one is told to end. npm runs its scripts through a shell that
 * passes no signal on: when the shell has gone, npm was told.
 */
export function endTogether(child) {
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => child.kill(signal));
  if (process.env.npm_lifecycle_event) setInterval(() => process.ppid !== parent && child.kill(), 250).unref();
  child.on('close', (code) => process.exit(code ?? 1));
}
