import { Redirect } from 'expo-router';

/** An address that no screen has, such as an old link, leads home. */
export default function SemEcra() {
  return <Redirect href="/" />;
}
