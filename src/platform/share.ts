import { Share } from 'react-native';

/** Opens the phone's own sheet with a text; resolves when it is closed again, whatever was chosen. */
export async function shareText(text: string): Promise<void> {
  await Share.share({ message: text });
}
