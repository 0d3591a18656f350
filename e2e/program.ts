import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { createInterface } from 'node:readline';

export interface Program {
  readonly url: string;
  /** Without a warning, as a power cut would. */
  end(): Promise<unknown>;
}

/** The built program on a free port, with a world that keeps nothing on the disk unless it is told where. */
export async function launchProgram(env: NodeJS.ProcessEnv = {}, args: readonly string[] = []): Promise<Program> {
  const program = spawn(process.execPath, ['--import', 'tsx', 'local/main.ts', '--test', ...args], {
    env: { ...process.env, PORT: '0', ...env },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  for await (const line of createInterface(program.stdout)) {
    const url = /http:\/\/\S+/.exec(line)?.[0];
    if (url) return { url, end: () => Promise.all([once(program, 'exit'), program.kill('SIGKILL')]) };
  }
  throw new Error('The program ended before it named its address');
}
