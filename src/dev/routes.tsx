import { Redirect } from 'expo-router';
import { use } from 'react';

type Gallery = typeof import('./gallery');
let gallery: Promise<Gallery> | undefined;

/** The gallery is a bundle of its own, fetched with the first of its screens. */
const load =
  // Spelt out, not IS_DEV: only so the bundler leaves the gallery out of members' builds.
  process.env.NODE_ENV !== 'production' || process.env.EXPO_PUBLIC_TEST_BUILD === '1'
    ? () => (gallery ??= import('./gallery'))
    : null;

function screen(name: keyof Gallery) {
  return function GalleryScreen() {
    if (!load) return <Redirect href="/" />;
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
export const Lists = screen('Lists');
export const Chrome = screen('Chrome');
export const J2bPreview = screen('J2bPreview');
