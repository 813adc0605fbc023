import type JsStack from 'expo-router/js-stack';
import type { ComponentProps } from 'react';

type Override = NonNullable<ComponentProps<typeof JsStack>['UNSTABLE_router']>;

interface Screen {
  name: string;
  params?: object;
}

const sameScreen = (a: Screen, b: Screen | undefined) =>
  a.name === b?.name && JSON.stringify(a.params ?? {}) === JSON.stringify(b.params ?? {});

/** A second tap can come before the first one's screen is there to take it: no screen lies over its own like. */
export const pushOnce: Override = (original) => ({
  getStateForAction(state, action, options) {
    const pushed = action.type === 'PUSH' && (action.payload as Screen | undefined);
    if (pushed && sameScreen(pushed, state.routes[state.index])) return state;
    return original.getStateForAction(state, action, options);
  },
});
