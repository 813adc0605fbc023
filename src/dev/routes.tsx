import { Redirect } from 'expo-router';
import { use } from 'react';

import { IS_DEV } from '@/platform/app-info';

type Gallery = typeof import('./gallery');
let gallery: Promise<Gallery> | undefined;

/** The gallery is a bundle of its own, fetched with the first of its screens. */
const load = () => (gallery ??= import('./gallery'));

function screen(name: keyof Gallery) {
  return function GalleryScreen() {
    if (!IS_DEV) return <Redirect href="/" />;
    const Screen = use(load())[name];
    return <Screen />;
  };
}

export const Foundations = screen('Foundations');
export const Pushed = screen('Pushed');
export const Components = screen('Components');
export const Selection = screen('Selection');
export const Inputs = screen('Inputs');
export const Overlays = screen('Overlays');
export const Chrome = screen('Chrome');
