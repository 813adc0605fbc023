import { LogBox } from 'react-native';

/** Development builds draw warnings over the app; the console has them all. */
LogBox.ignoreAllLogs();
