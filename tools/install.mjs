/**
 * Installs what the program and its checks need and the machine doesn't have. Plain JavaScript without packages, since
 * it runs before there are any.
 */
import { spawnSync } from 'node:child_process';
import { accessSync, constants, readFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));

/** @param {string} command @param {string[]} args */
function run(command, args) {
  console.log(`> ${command} ${args.join(' ')}`);
  const { status, error } = spawnSync(command, args, {
    cwd: root,
    stdio: 'inherit',
    // On Windows npm is a script, which only a shell starts.
    shell: process.platform === 'win32',
  });
  if (error) throw error;
  if (status !== 0) process.exit(status ?? 1);
}

/** The installed packages as npm notes them down, by folder. @param {string} file @returns {Record<string, any>} */
function readPackages(file) {
  try {
    return JSON.parse(readFileSync(join(root, file), 'utf8')).packages;
  } catch {
    return {};
  }
}

function hasAllPackages() {
  const installed = readPackages('node_modules/.package-lock.json');
  return Object.entries(readPackages('package-lock.json')).every(([folder, wanted]) => {
    // The project itself, and what only other machines need.
    if (folder === '' || (wanted.optional && !installed[folder])) return true;
    return installed[folder]?.version === wanted.version;
  });
}

/** An older Node would fail somewhere inside a package, in words that help nobody. */
function requireNode() {
  const { engines } = JSON.parse(readFileSync(join(root, 'package.json'), 'utf8'));
  const oldest = engines.node.replace('>=', '');
  const { node } = process.versions;
  if (node.localeCompare(oldest, 'en', { numeric: true }) >= 0) return;
  console.error(`This needs Node.js ${oldest} or newer, and here is ${node}: see https://nodejs.org`);
  process.exit(1);
}

export function installPackages() {
  requireNode();
  // Warnings about packages are for whoever chooses them, not for a newcomer.
  if (!hasAllPackages()) run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']);
}

/** The browser for the tests: `CHROMIUM`, or one of the usual names on the path. @returns {string | undefined} */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders = (process.env.PATH ?? '').split(delimiter);
  const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
  const files = folders.flatMap((folder) => names.map((name) => join(folder, name)));
  return files.find((file) => {
    try {
      accessSync(file, constants.X_OK);
      return true;
    } catch {
      return false;
    }
  });
}

/** Installs Chromium where that can be done without asking anybody; says what to install elsewhere. */
export function installChromium() {
  if (findChromium()) return;
  const mayInstall = process.getuid?.() === 0 && spawnSync('apt-get', ['--version']).status === 0;
  if (!mayInstall) {
    console.error('The browser tests need Chromium: install it, or name its program in the variable CHROMIUM.');
    process.exit(1);
  }
  process.env.DEBIAN_FRONTEND = 'noninteractive';
  run('apt-get', ['update', '-qq']);
  run('apt-get', ['install', '-y', '-qq', '--no-install-recommends', 'chromium', 'fonts-liberation']);
}
