/** Where a browser can't share, nothing happens. */
export async function shareText(text: string): Promise<void> {
  await navigator.share?.({ text });
}
