import { useState } from 'react';
import { type AcessoAoModulo, apiAcessosModulo } from '@/data/api';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { Label, Ligacao, Pilha, Text } from '@/ui';
import { diaEHora } from '@/ui/datas';

const MOSTRADOS = 30;

/** The latest people who opened a module's data, once asked for. */
export function QuemAbriu({ atletaId, modulo }: { atletaId: string; modulo: string }) {
  const { t } = useI18n();
  const [acessos, setAcessos] = useState<AcessoAoModulo[]>();
  const { fazer: ver, aFazer } = useAcao(
    async ({ token }) => setAcessos((await apiAcessosModulo(token, atletaId, modulo)).acessos),
    { titulo: t('escolar.erroAcao'), semLogin: false },
  );
  if (!acessos) return <Ligacao icon="eye" label={t('escolar.verQuemAbriu')} disabled={aFazer} onPress={ver} />;
  return (
    <Pilha gap={4}>
      <Label>{t('escolar.quemAbriu')}</Label>
      {!acessos.length && <Text letra="detalhe">{t('escolar.quemAbriuVazio')}</Text>}
      {acessos.slice(0, MOSTRADOS).map(({ quem, em }, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the list is loaded once and never changes.
        <Text key={i} letra="detalhe">
          {`${quem} · ${diaEHora(em)}`}
        </Text>
      ))}
    </Pilha>
  );
}
