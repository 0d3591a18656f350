/**
 * The hours engine in a page of its own, as the app's hidden web view loads it. The build packs it into one document.
 */
import '#hos_engine/older_web_views.ts';
import { logsDetailedHistory } from '#hos_engine/hos_engine.ts';
import type { EngineArguments, LogsDetailedHistoryResult } from '#hos_engine/hos_engine_types.ts';

export interface EngineRequest {
  readonly funcName: string;
  readonly uuid: string;
  readonly args: readonly unknown[];
}

/** The page's global names: the app runs the first two, and the web view gives the third. */
export interface EnginePage {
  __boot?: () => void;
  __callRivudi?: (request: EngineRequest) => void;
  readonly postToApp: (text: string) => void;
}

export function openEnginePage(page: EnginePage): void {
  const send = (message: unknown) => page.postToApp(JSON.stringify([message]));
  page.__boot = () => send({ booted: true });
  // Always an answer: after half a minute without one the app gives the page up until it is restarted.
  page.__callRivudi = ({ funcName, uuid, args }) => send({ uuid, result: answer(funcName, args) });
}

function answer(funcName: string, args: unknown): LogsDetailedHistoryResult {
  if (funcName === 'logsDetailedHistory' && hasSevenArguments(args)) return logsDetailedHistory(...args);
  return { Summary: null, Detail: null, Err: { message: `The hours engine has no operation ${funcName}.` } };
}

/** The engine itself answers with an error to what it can't read. */
function hasSevenArguments(args: unknown): args is EngineArguments {
  return Array.isArray(args) && args.length === 7;
}
