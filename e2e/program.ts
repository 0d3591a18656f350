import { spawn } from 'node:child_process';
import { createInterface } from 'node:readline';

export interface Program {
  readonly url: string;
  end(): void;
}

/** The built program on a free port, with a world that keeps nothing on the disk. */
export async function launchProgram(): Promise<Program> {
  const program = spawn(process.execPath, ['--import', 'tsx', 'local/main.ts', '--test'], {
    env: { ...process.env, PORT: '0' },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  for await (const line of createInterface(program.stdout)) {
    const url = /http:\/\/\S+/.exec(line)?.[0];
    if (url) return { url, end: () => program.kill() };
  }
  throw new Error('The program ended before it named its address');
}
