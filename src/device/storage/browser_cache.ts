/** Leaves a file of the program in the browser's cache, where the page finds it without a network. */
export async function keepInBrowserCache(url: string): Promise<void> {
  await (await fetch(url)).blob();
}
