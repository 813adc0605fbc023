import { Redirect } from 'expo-router';
import { lazy } from 'react';

import { IS_DEV } from '@/platform/app-info';

// The gallery comes as a bundle of its own with the first of its screens; product builds never ask for it.
const gallery = () => import('./gallery');
type Name = keyof Awaited<ReturnType<typeof gallery>>;

const screen = (name: Name) =>
  IS_DEV ? lazy(async () => ({ default: (await gallery())[name] })) : () => <Redirect href="/" />;

export const Foundations = screen('Foundations');
export const Pushed = screen('Pushed');
export const Components = screen('Components');
export const Selection = screen('Selection');
export const Inputs = screen('Inputs');
export const Overlays = screen('Overlays');
export const Chrome = screen('Chrome');
