import { useRouter } from 'expo-router';

/** One screen back; a screen opened by a link has none behind it and leads to the start. */
export function useGoBack(): () => void {
  const router = useRouter();
  return () => {
    if (router.canGoBack()) router.back();
    else router.replace('/');
  };
}
