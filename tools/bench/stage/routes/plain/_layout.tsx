import JsStack from 'expo-router/js-stack';

export default function Layout() {
  return (
    <JsStack screenOptions={{ headerShown: false, animation: 'slide_from_right', cardStyle: { flex: 1 } }} />
  );
}
