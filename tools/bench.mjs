// npm run bench [-- topic …]: how large and how quick the app is. Figures to read, never a failure.
import { installPackages } from './prepare.mjs';

installPackages();
await import('./bench/report.mjs');
