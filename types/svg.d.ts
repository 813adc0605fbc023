import 'react-native-svg';

// phosphor-react-native passes className, which react-native-svg's types lack.
declare module 'react-native-svg/lib/typescript/elements/Svg' {
  interface SvgProps {
    className?: string;
  }
}
