import type { ReactNode } from 'react';
import type { SituacaoDoAtleta } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, Text, Toque } from '@/ui';
import { ESTADOS_DOCUMENTO } from '../estados';
import { ComEstado } from './ComEstado';
import { comValidade } from './comValidade';
import { tiposAMostrar } from './regras';

interface Props {
  atleta: SituacaoDoAtleta;
  /** No longer of the club, which still holds their papers. */
  saiu: boolean;
  alternar: (atleta: string) => void;
  /** The athlete's documents, while they are open. */
  children: ReactNode;
}

export function CartaoDoAtleta({ atleta, saiu, alternar, children }: Props) {
  const { t } = useI18n();
  const { atleta_id, atleta_nome, em_dia, tipos } = atleta;
  return (
    <Cartao testID="atleta-do-clube" gap={6} style={{ marginBottom: 12 }}>
      <Toque
        aria-expanded={!!children}
        onPress={() => alternar(atleta_id)}
        style={{ paddingVertical: 13, marginTop: -13, marginBottom: -9 }}
      >
        <ComEstado
          icon={children ? 'chevron-down' : 'chevron-right'}
          texto={atleta_nome}
          estado={saiu ? undefined : ESTADOS_DOCUMENTO[em_dia ? 'em_dia' : 'em_falta']}
        />
      </Toque>
      {saiu && <Text letra="detalhe">{t('secretaria.jaNaoEDoClube')}</Text>}
      {tiposAMostrar(tipos).map(({ tipo, nome, validade, estado }) => (
        <ComEstado key={tipo} detalhe texto={comValidade(nome, validade)} estado={ESTADOS_DOCUMENTO[estado]} />
      ))}
      {children}
    </Cartao>
  );
}
