import 'react-native-svg';

// phosphor-react-native passes className, which react-native-svg's types lack.
declare module 'react-native-svg' {
  interface SvgProps {
    className?: string;
  }
}
