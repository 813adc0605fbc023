/** The bundler puts the app's configuration here as text; in unit tests there is none. */
export const manifest: { version?: string; extra?: Record<string, unknown> } = JSON.parse(
  process.env.APP_MANIFEST ?? '{}',
);
