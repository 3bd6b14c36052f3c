import { View } from 'react-native';
import { Label } from '@/ui';
import { DatePicker } from '@/ui/DatePicker';

/** The day of a session or a training, which may lie in the next season or the one after it. */
export function DiaDoTreino({ label, ...dia }: { label: string; value: string; onChange: (dia: string) => void }) {
  return (
    <View>
      <Label campo>{label}</Label>
      <DatePicker seguida {...dia} maxYear={new Date().getFullYear() + 2} />
    </View>
  );
}
