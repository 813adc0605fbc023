/** Development builds draw errors over the app; the console has them all. */
if (process.env.NODE_ENV !== 'production') {
  // The overlay's own switch isn't open to apps.
  const style = document.createElement('style');
  style.textContent = '#error-toast { display: none }';
  document.head.append(style);
}
