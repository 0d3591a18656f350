/*
 * Serves the web pages' Roboto files in three weights, read from the installed npm package at each
 * request.
 */
import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import type { CloudRoute } from '../server.ts';

/**
 * An ES module has no require of its own to find a package's files with.
 */
const { resolve } = createRequire(import.meta.url);
/**
 * The weight becomes part of a file name, so only these texts may pass.
 */
const weights: readonly string[] = ['400', '500', '700'];

/** The letters of the cloud's web pages. */
export const routes: readonly CloudRoute[] = [
  {
    method: 'GET',
    path: '/fonts/:weight',
    async answer({ params: { weight = '' } }) {
      if (!weights.includes(weight)) return { status: 404 };
      return {
        headers: { 'content-type': 'font/woff2', 'cache-control': 'max-age=86400' },
        body: await readFile(resolve(`@fontsource/roboto/files/roboto-latin-${weight}-normal.woff2`)),
      };
    },
  },
];
