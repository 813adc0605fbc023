import { Asset } from 'expo-asset';

export async function readAsset(asset: number): Promise<string> {
  const answer = await fetch(Asset.fromModule(asset).uri);
  if (!answer.ok) throw new Error(`The asset could not be read (${answer.status})`);
  return answer.text();
}
