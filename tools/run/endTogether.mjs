const parent = process.ppid;

/**
 * Ends a child process when this process is told to end. npm runs scripts through a shell that doesn't forward signals,
 * so this also counts if the shell ends.
 */
export function endTogether(child) {
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => child.kill(signal));
  if (process.env.npm_lifecycle_event) setInterval(() => process.ppid !== parent && child.kill(), 250).unref();
  child.on('close', (code) => process.exit(code ?? 1));
}
