const parent = process.ppid;

/**
 * Ends a child process when this process receives a termination signal. npm runs scripts through a shell that doesn't
 * forward signals, so the child also ends when the shell does.
 */
export function endTogether(child) {
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => child.kill(signal));
  if (process.env.npm_lifecycle_event) setInterval(() => process.ppid !== parent && child.kill(), 250).unref();
  child.on('close', (code) => process.exit(code ?? 1));
}
