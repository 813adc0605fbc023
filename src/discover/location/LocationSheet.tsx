import { LocationDiscoverSheet } from '@/ui/states/LocationDiscoverSheet';

interface LocationSheetProps {
  open: boolean;
  onAllow: () => void;
  onTypeCity: () => void;
  onClose: () => void;
}

/** Explains the location in Discover's own words, before the permission is asked for. */
export function LocationSheet({ open, onAllow, onTypeCity, onClose }: LocationSheetProps) {
  return (
    <LocationDiscoverSheet
      texts="j4.loc"
      open={open}
      onContinue={onAllow}
      onTypeCity={onTypeCity}
      onNotNow={onClose}
    />
  );
}
