import { Asset } from 'expo-asset';
import { File } from 'expo-file-system';

/** The text of a file that is packaged with the app. */
export async function readAsset(asset: number): Promise<string> {
  // A packaged picture passes for downloaded under its resource's bare name, which is no file; a copy does not.
  const { name, type, hash, uri } = Asset.fromModule(asset);
  const { localUri } = await new Asset({ name, type, hash, uri }).downloadAsync();
  return new File(localUri ?? uri).text();
}
