/** Gives a test that is true only the first time it gets a key, as far as the last `limit` keys go. */
export function firstTime(limit: number): (key: string) => boolean {
  const keys: string[] = [];
  return (key) => {
    if (keys.includes(key)) return false;
    if (keys.push(key) > limit) keys.shift();
    return true;
  };
}
