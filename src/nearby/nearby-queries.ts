import { skipToken } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';

import { discoverApi } from '@/core/deck/discover-api';
import { useMemberQuery } from '@/core/member-query';
import { keys } from '@/core/query-keys';

/** Read whenever the tab comes to the front: people come and go meanwhile, and the member answers some of them. */
const useFresh = () => ({ subscribed: useIsFocused(), staleTime: 0 });

/** For a map of this size, in whole numbers. */
export const useNearby = (width: number, height: number) =>
  useMemberQuery({
    ...useFresh(),
    queryKey: keys.discover.nearby(width, height),
    queryFn: () => discoverApi.nearby(width, height),
    enabled: width > 0 && height > 0,
  });

export const useSpotPeople = (spotId: number | null) =>
  useMemberQuery({
    ...useFresh(),
    queryKey: keys.discover.spotPeople(spotId ?? 0),
    queryFn: spotId === null ? skipToken : () => discoverApi.spotPeople(spotId),
  });
