// A new thread reads no TypeScript until it is told how.
import { register } from 'tsx/esm/api';

register();
await import('./painter_thread.ts');
