import { type ComponentProps, useId } from 'react';
import { View } from 'react-native';
import { Input, Label } from '@/ui';

type Props = Omit<ComponentProps<typeof Input>, 'aria-labelledby'> & { label: string };

/** A field under the caption that names it. */
export function OnboardingCampo({ label, ...campo }: Props) {
  const legenda = useId();
  return (
    <View>
      <Label id={legenda}>{label}</Label>
      <Input {...campo} aria-labelledby={legenda} />
    </View>
  );
}
