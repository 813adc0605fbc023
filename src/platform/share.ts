import { Share } from 'react-native';

import { appPhase, onAppPhase } from './lifecycle';

/** A sheet that hasn't come by then won't. */
const OPENS_WITHIN_MS = 3_000;

/** Opens the phone's own sheet with a text; resolves when it is closed again, whatever was chosen. */
export async function shareText(text: string): Promise<void> {
  await Share.share({ message: text });
  // Android answers as soon as it is asked for the sheet.
  await new Promise<void>((resolve) => {
    const end = () => {
      clearTimeout(unopened);
      stop();
      resolve();
    };
    const unopened = setTimeout(() => appPhase() === 'active' && end(), OPENS_WITHIN_MS);
    const stop = onAppPhase((phase) => phase === 'active' && end());
  });
}
