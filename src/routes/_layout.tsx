export { CrashBoundary as ErrorBoundary } from '@/shell/CrashBoundary';
export { RootLayout as default } from '@/shell/RootLayout';
