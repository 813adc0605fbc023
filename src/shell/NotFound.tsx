import { Redirect } from 'expo-router';

/** A path without a screen starts over at the boot, which knows where the member belongs. */
export const NotFound = () => <Redirect href="/" />;
