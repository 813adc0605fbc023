// The bundler's transformer. An icon of the outline set comes with six weights as ready elements, inside three
// components; what is built instead is the three paths that the app draws.
const { readFileSync } = require('node:fs');
const path = require('node:path');
const expo = require('@expo/metro-config/babel-transformer');

const ICON = /phosphor-react-native[\\/]src[\\/]icons[\\/](\w+)\.tsx$/;
const WEIGHTS = ['regular', 'bold', 'fill'];
const DRAWER = require.resolve('../src/ui/outline-icon.tsx');

function pathsOf(drawings) {
  const pathOf = (weight) => {
    const [drawing] = new RegExp(`'${weight}',[^]*?</>`).exec(drawings);
    // A part may begin with a relative move, which counts from the corner.
    return [...drawing.matchAll(/ d="([^"]+)"/g)].map(([, part]) => part).join('M0 0');
  };
  return Object.fromEntries(WEIGHTS.map((weight) => [weight, pathOf(weight)]));
}

function sourceOf(name, folder) {
  const paths = pathsOf(readFileSync(path.join(folder, `../defs/${name}.tsx`), 'utf8'));
  return `import { outlineIcon } from ${JSON.stringify(path.relative(folder, DRAWER))};
export const ${name}Icon = outlineIcon(${JSON.stringify(paths)});`;
}

module.exports = {
  ...expo,
  transform(file) {
    const name = ICON.exec(file.filename)?.[1];
    if (!name) return expo.transform(file);
    const folder = path.resolve(file.options.projectRoot, path.dirname(file.filename));
    return expo.transform({ ...file, src: sourceOf(name, folder) });
  },
};
