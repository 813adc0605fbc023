import { useState } from 'react';

/** The saved answer until the member touches it, so that a save that ends late still shows. */
export function useChoice<Choice>(saved: Choice): [Choice, (choice: Choice) => void] {
  const [own, setOwn] = useState<{ choice: Choice }>();
  return [own ? own.choice : saved, (choice) => setOwn({ choice })];
}
