// Runs the program from a fresh clone on: node tools/start.mjs [--dev]
import { installPackages } from './install.mjs';

installPackages();
const { register } = await import('tsx/esm/api');
register();
await import('../local/main.ts');
