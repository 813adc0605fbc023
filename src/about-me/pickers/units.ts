import { create } from 'zustand';

import { devicePrefs } from '@/core/storage';

const HEIGHT_KEY = 'about.unit.height';
const WEIGHT_KEY = 'about.unit.weight';

interface PickerUnits {
  heightUnit: 'cm' | 'ftin';
  weightUnit: 'kg' | 'lb';
  setHeightUnit: (unit: PickerUnits['heightUnit']) => void;
  setWeightUnit: (unit: PickerUnits['weightUnit']) => void;
}

/** How this phone shows a height and a weight; the service never hears of it. */
export const usePickerUnits = create<PickerUnits>((set) => ({
  heightUnit: devicePrefs.getString(HEIGHT_KEY) === 'ftin' ? 'ftin' : 'cm',
  weightUnit: devicePrefs.getString(WEIGHT_KEY) === 'lb' ? 'lb' : 'kg',
  setHeightUnit(heightUnit) {
    devicePrefs.set(HEIGHT_KEY, heightUnit);
    set({ heightUnit });
  },
  setWeightUnit(weightUnit) {
    devicePrefs.set(WEIGHT_KEY, weightUnit);
    set({ weightUnit });
  },
}));
