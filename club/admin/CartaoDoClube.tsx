import type { ReactNode } from 'react';
import type { ClubeAdmin } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, Ligacao, Text } from '@/ui';
import { Acoes } from '../secretaria/Acoes';

/** A name, and beside it what it is or where to find it. */
export function Nome({ nome, depois }: { nome: string; depois?: ReactNode }) {
  return (
    <Text letra="forte" peso={700}>
      {nome}
      {!!depois && <Text cor="textMuted" peso={400}>{` · ${depois}`}</Text>}
    </Text>
  );
}

interface Props {
  clube: ClubeAdmin;
  ocupado: boolean;
  editar: () => void;
  eliminar: () => void;
}

export function CartaoDoClube({ clube, ocupado, editar, eliminar }: Props) {
  const { t } = useI18n();
  const { nome, tipo, localidade, proposal_status, is_global, membros } = clube;
  const { equipas, treinadores, atletas } = membros;
  const contas = [
    t(equipas === 1 ? 'adminClubes.team' : 'adminClubes.teams', { n: equipas }),
    t(treinadores === 1 ? 'adminClubes.coach' : 'adminClubes.coaches', { n: treinadores }),
    t(atletas === 1 ? 'adminClubes.athlete' : 'adminClubes.athletes', { n: atletas }),
  ];
  return (
    <Cartao gap={4} testID="clube">
      <Nome nome={nome} depois={tipo} />
      <Text letra="detalhe">
        {[localidade ?? '—', proposal_status, is_global && t('adminClubes.global')].filter(Boolean).join(' · ')}
      </Text>
      <Text letra="miudo">{contas.join(' · ')}</Text>
      <Acoes>
        <Ligacao
          label={t('common.edit')}
          aria-label={`${t('common.edit')} ${nome}`}
          disabled={ocupado}
          onPress={editar}
        />
        <Ligacao
          label={t('common.delete')}
          aria-label={`${t('common.delete')} ${nome}`}
          cor="mau"
          disabled={ocupado}
          onPress={eliminar}
        />
      </Acoes>
    </Cartao>
  );
}
