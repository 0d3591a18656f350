/** The stream player without subtitles and protected videos. The package has types for the whole one alone. */
declare module 'hls.js/light' {
  export * from 'hls.js';
  export { default } from 'hls.js';
}
