import black from 'vazir-font/dist/Vazir-Black.woff2';
import bold from 'vazir-font/dist/Vazir-Bold.woff2';
import light from 'vazir-font/dist/Vazir-Light.woff2';
import medium from 'vazir-font/dist/Vazir-Medium.woff2';
import regular from 'vazir-font/dist/Vazir-Regular.woff2';
import thin from 'vazir-font/dist/Vazir-Thin.woff2';

const FACES = { 100: thin, 300: light, 400: regular, 500: medium, 700: bold, 900: black };

/** Declares the typeface; the browser fetches a weight when a text first uses it. */
export function loadFonts(): void {
  if (document.getElementById('vazir')) return;
  const style = document.createElement('style');
  style.id = 'vazir';
  style.textContent = Object.entries(FACES)
    .map(([weight, asset]) => {
      const url = typeof asset === 'string' ? asset : asset.uri;
      return `@font-face{font-family:Vazir;font-weight:${weight};font-display:block;src:url("${url}") format("woff2")}`;
    })
    .join('');
  document.head.appendChild(style);
}
