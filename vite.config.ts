import { fileURLToPath } from 'node:url';
import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';
import { drawnGlyphs } from './tools/page_build/drawn_glyphs.ts';
import { firstScreenChunks } from './tools/page_build/first_screen_chunks.ts';
import { packedPages } from './tools/page_build/packed_page.ts';
import { stylesOnNeed } from './tools/page_build/styles_on_need.ts';

// A package's browser version (Name.web.js) goes before its phone version (Name.js).
const extensions = ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.mjs', '.js', '.json'];

export default defineConfig({
  plugins: [react(), drawnGlyphs(), packedPages(), stylesOnNeed(), firstScreenChunks()],
  // react-native-web says `global` where it stops an animation; a browser has no such name.
  define: { global: 'globalThis' },
  resolve: {
    alias: [
      {
        find: /^react-native$/,
        replacement: fileURLToPath(new URL('./tools/page_build/react_native_web.js', import.meta.url)),
      },
      {
        find: /^.*\/NativeSvgSoundModule$/,
        replacement: fileURLToPath(new URL('./tools/page_build/no_touch_sound.js', import.meta.url)),
      },
      { find: '@react-native/assets-registry/registry', replacement: 'react-native-web/asset-registry' },
      // Else Vite bundles moment twice, and its locales register with the copy that nobody uses.
      { find: /^moment$/, replacement: 'moment/moment.js' },
    ],
    extensions,
  },
  // The development server bundles the packages by itself and does not read resolve.extensions for that.
  optimizeDeps: { rolldownOptions: { resolve: { extensions } } },
  build: {
    target: 'es2022',
    // Each font stands for a few letters, and is fetched where a text has them.
    assetsInlineLimit: (file) => (/\.woff2?$/.test(file) ? false : undefined),
    // Another folder lets two runs of the browser tests work in one checkout.
    outDir: process.env.BUILD_DIR ?? 'dist',
    rolldownOptions: { input: ['index.html', 'phone.html', 'app.html', 'faults.html', 'office.html'] },
  },
});
