import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { createInterface } from 'node:readline';
import type { Readable } from 'node:stream';
import type { Levers } from '#local/levers/levers.ts';

export interface Program {
  readonly url: string;
  /** Ends the program without a warning, as a power cut would. */
  end(): Promise<unknown>;
}

/** The built program on a free port, with a world that keeps nothing on the disk unless it is told where. */
export async function launchProgram(env: NodeJS.ProcessEnv = {}, args: readonly string[] = []): Promise<Program> {
  const { WORLD_BUNDLE } = process.env;
  const main = WORLD_BUNDLE ? [`${WORLD_BUNDLE}/main.js`] : ['--import', 'tsx', 'local/main.ts'];
  const program = spawn(process.execPath, [...main, '--test', ...args], {
    env: { ...process.env, PORT: '0', ...env },
    // By the last of these channels the program learns that its test has gone.
    stdio: ['ignore', 'pipe', 'inherit', 'ipc'],
  });
  // The exit is waited for from the start: for a program that has crashed before its end, the event would never come.
  const exited = once(program, 'exit');
  for await (const line of createInterface(program.stdout as Readable)) {
    const url = /http:\/\/\S+/.exec(line)?.[0];
    if (url) return { url, end: () => Promise.all([exited, program.kill('SIGKILL')]) };
  }
  throw new Error('The program ended before it named its address');
}

/** Pulls one of the levers of `local/levers/`. */
export async function pullLever<Name extends keyof Levers>(
  programUrl: string,
  name: Name,
  ...[args]: Parameters<Levers[Name]>
): Promise<Awaited<ReturnType<Levers[Name]>>> {
  const answer = await fetch(`${programUrl}/local/levers/${name}`, {
    method: 'POST',
    headers: { origin: programUrl },
    body: JSON.stringify(args ?? {}),
  });
  if (!answer.ok) throw new Error(`The lever "${name}" refused: ${await answer.text()}`);
  return answer.json();
}
