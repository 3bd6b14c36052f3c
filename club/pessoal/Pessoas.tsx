import type { Dispatch, SetStateAction } from 'react';
import { apiRetirarMembroDoClube, type DadosDaEntidade, type MembroDoClube } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, confirmar, Pilha, Resto, Text } from '@/ui';
import type { Desfecho } from '../useDesfecho';
import { useMudanca } from '../useMudanca';
import { BlocoDoCargo } from './BlocoDoCargo';
import { CARGOS, type Cargo, type Codigos } from './cargos';

interface Props {
  dados: DadosDaEntidade;
  pode: { validado: boolean; gereCoordenadores: boolean; secretaria: boolean };
  codigos: Codigos;
  setCodigos: Dispatch<SetStateAction<Codigos>>;
  desfecho: Desfecho;
  recarregar: () => Promise<void>;
}

/** As many blocks as a phone shows at once. */
const A_VISTA = 2;

/** A club's director and staff. People are named by the code that they gave, never looked up. */
export function Pessoas({ dados, pode, codigos, setCodigos, desfecho, recarregar }: Props) {
  const { t } = useI18n();
  const { entidade, membros = [] } = dados;
  const { fazer: mudar, aFazer } = useMudanca(desfecho, recarregar);
  const gere = { coordenador: pode.gereCoordenadores, fisio: true, administrativo: pode.secretaria };

  const escrever = ({ papel }: Cargo, codigo: string) => setCodigos((antes) => ({ ...antes, [papel]: codigo }));
  const nomear = (cargo: Cargo, codigo: string) =>
    mudar(async (token) => {
      await cargo.nomear(token, entidade.id, codigo);
      escrever(cargo, '');
      return t(cargo.feito);
    });
  const retirar = ({ id, nome }: MembroDoClube) =>
    confirmar(t('subscricao.retirarPapelTitulo', { nome: nome || '—' }), t('subscricao.retirarPapelTxt'), {
      label: t('subscricao.retirar'),
      onPress: () =>
        mudar(async (token) => {
          await apiRetirarMembroDoClube(token, entidade.id, id);
          return t('subscricao.papelRetirado');
        }),
    });

  const desenhar = (cargo: Cargo) => (
    <BlocoDoCargo
      key={cargo.papel}
      cargo={cargo}
      membros={membros.filter(({ papel }) => papel === cargo.papel)}
      gere={gere[cargo.papel]}
      ocupado={aFazer}
      codigo={codigos[cargo.papel]}
      escrever={(codigo) => escrever(cargo, codigo)}
      nomear={(codigo) => nomear(cargo, codigo)}
      retirar={retirar}
    />
  );
  return (
    <Cartao title={t('subscricao.pessoasTitulo')} gap={12}>
      <Pilha gap={2}>
        <Text letra="forte">{entidade.dirigente?.nome || '—'}</Text>
        <Text letra="nota">{t('subscricao.dirigenteTxt')}</Text>
      </Pilha>
      {pode.validado && CARGOS.slice(0, A_VISTA).map(desenhar)}
      <Resto>
        {pode.validado && CARGOS.slice(A_VISTA).map(desenhar)}
        <Text letra="nota">{t(pode.validado ? 'subscricao.pessoasNota' : 'subscricao.pessoasPorValidar')}</Text>
      </Resto>
    </Cartao>
  );
}
