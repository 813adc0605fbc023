import { useIsFocused } from 'expo-router';

import { useMemberQuery } from '@/core/member-query';

import { listQuery } from './notifications-api';

/** Newest first; read while its screen is in front. */
export const useNotificationList = () => useMemberQuery({ ...listQuery, subscribed: useIsFocused() });
