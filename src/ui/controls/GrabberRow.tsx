import { SheetTop } from './headers';

/** The head of a sheet that shows nothing but its grab handle. */
export const GrabberRow = () => <SheetTop mark={false} />;
