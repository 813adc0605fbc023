/** Rejects when nothing was copied: the browser allows it only right after a touch. */
export async function copyText(text: string): Promise<void> {
  await navigator.clipboard.writeText(text);
}
