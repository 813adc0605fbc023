import { useRouter } from 'expo-router';

/** Opens the help centre. */
export function useSupportContact(): () => void {
  const router = useRouter();
  return () => router.push('/help');
}
