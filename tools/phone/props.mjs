// What the phone's views would refuse: a prop of the wrong kind, a length or colour that is none.
const KINDS = {
  StringTypeAnnotation: 'string',
  BooleanTypeAnnotation: 'boolean',
  DoubleTypeAnnotation: 'number',
  FloatTypeAnnotation: 'number',
  Int32TypeAnnotation: 'number',
};
const LENGTH =
  /^(width|height|(min|max)(Width|Height)|(margin|padding)\w*|top|left|right|bottom|start|end|inset|flexBasis|\w*[gG]ap|border\w*(Radius|Width)|fontSize|lineHeight|letterSpacing|opacity|flex|flexGrow|flexShrink|zIndex|elevation)$/;
const COLOR = /(^color|[cC]olor)$/;

export const propChecker = (views, fault) =>
  function checkProps(name, props) {
    const own = views[name]?.props ?? [];
    for (const { name: prop, typeAnnotation } of own) {
      const value = props[prop];
      if (value === undefined || value === null) continue;
      const kind = KINDS[typeAnnotation.type];
      if (kind && typeof value !== kind)
        fault('prop', {
          message: `${name}.${prop} is ${typeof value} ${String(value).slice(0, 80)}, not ${kind}`,
        });
      if (typeAnnotation.type === 'StringEnumTypeAnnotation' && !typeAnnotation.options.includes(value))
        fault('prop', { message: `${name}.${prop} is "${value}", not one of ${typeAnnotation.options}` });
    }
    for (const [prop, value] of Object.entries(props)) {
      if (typeof value === 'number' && !Number.isFinite(value))
        fault('prop', { message: `${name}.${prop} is ${value}`, stack: new Error().stack });
      if (/^RNSVG/.test(name) || value === null || value === undefined) continue;
      if (
        LENGTH.test(prop) &&
        typeof value !== 'number' &&
        !(typeof value === 'string' && /^(auto|-?[\d.]+%)$/.test(value))
      )
        fault('prop', { message: `${name}.${prop} is ${JSON.stringify(value)}` });
      if (COLOR.test(prop) && typeof value !== 'number')
        fault('prop', { message: `${name}.${prop} is ${JSON.stringify(value)}` });
      if (prop === 'transform' && Array.isArray(value))
        for (const step of value)
          for (const [key, one] of Object.entries(step))
            if (
              typeof one === 'number'
                ? !Number.isFinite(one)
                : !(/^(rotate|skew)/.test(key)
                    ? /^-?[\d.e-]+(deg|rad)$/.test(one)
                    : /^-?[\d.e-]+%$/.test(one)) && key !== 'matrix'
            )
              fault('prop', { message: `${name}.transform ${key} is ${JSON.stringify(one)}` });
    }
  };
