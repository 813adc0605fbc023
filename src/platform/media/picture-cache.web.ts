/** A page has no say over the browser's cache, and makes no copies of its own. */
export async function clearPictures(): Promise<void> {}
