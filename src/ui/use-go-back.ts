import { useRouter, type Href } from 'expo-router';

/** One screen back; a screen with none behind it, as one opened by a link, leads to `fallback`. */
export function useGoBack(fallback: Href = '/'): () => void {
  const router = useRouter();
  return () => {
    if (router.canGoBack()) router.back();
    else router.replace(fallback);
  };
}
