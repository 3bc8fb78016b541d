import { spawn, type ChildProcess } from 'node:child_process';

const LAST_LINES = 50;

/** The dots of passed tests would push the failure off the screen. */
const saysSomething = (line: string): boolean => /[^\s·]/u.test(line);

export interface Step {
  name: string;
  command: string;
  env?: Record<string, string>;
}

/** Runs the step quietly; gives the end of its output when it fails, null when it passes. */
export function run({ command, env }: Step): Promise<string | null> {
  return new Promise((done) => {
    const child = spawn(command, {
      shell: true,
      env: { ...process.env, NO_COLOR: '1', NODE_NO_WARNINGS: '1', NG_CLI_ANALYTICS: 'false', ...env },
    });
    const lines: string[] = [];
    const keep = (data: Buffer) => lines.push(...data.toString().split('\n'));
    child.stdout.on('data', keep);
    child.stderr.on('data', keep);
    child.on('close', (code) => done(code === 0 ? null : lines.filter(saysSomething).slice(-LAST_LINES).join('\n')));
  });
}

/** A process that runs beside us and ends with us. */
export function beside(command: string, words: string[], env: Record<string, string> = {}): ChildProcess {
  const child = spawn(command, words, { stdio: 'inherit', env: { ...process.env, ...env } });
  process.on('exit', () => child.kill());
  // Ended by a signal, a process has no "exit" and would leave the child on its port.
  for (const signal of ['SIGINT', 'SIGTERM'] as const) process.once(signal, () => process.exit(130));
  return child;
}

export async function answers(address: string, seconds: number): Promise<boolean> {
  for (const end = Date.now() + seconds * 1000; Date.now() < end; await new Promise((next) => setTimeout(next, 200))) {
    if (
      await fetch(address).then(
        ({ status }) => status < 500,
        () => false,
      )
    )
      return true;
  }
  return false;
}
