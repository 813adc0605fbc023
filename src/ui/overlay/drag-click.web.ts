const swallow = (event: Event) => {
  event.preventDefault();
  event.stopPropagation();
};

/** At the end of a drag: a browser clicks whatever the mouse took along. */
export function ignoreClick(): void {
  window.addEventListener('click', swallow, { capture: true, once: true });
  setTimeout(() => window.removeEventListener('click', swallow, { capture: true }));
}
