import { usePrivacy } from '@/safety/safety-api';

/** Whether the phone's position is used, as a band. On until the service has said otherwise. */
export const useLocationSharing = (): boolean => usePrivacy().data?.approximateLocation !== false;
