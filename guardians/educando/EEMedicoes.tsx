import { useState } from 'react';
import { apiMedicoesEE, apiRegistarMedicaoEE, type MedicaoEE } from '@/data/api';
import { hoje } from '@/data/dias';
import { type Recarga, useCarregar } from '@/shell/carregar';
import { exigirQueChegou } from '@/shell/exigirQueChegou';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { useDiaProposto } from '@/shell/useAgora';
import { usePerguntarAoSair } from '@/shell/useSairDoFormulario';
import { useTentativa } from '@/shell/useTentativa';
import { appAlert, Grupo, lerMedida, Pilha, SecondaryButton, Text } from '@/ui';
import { Crescimento } from '../Crescimento';
import { AZUL_VERDE } from '../cores';
import { EcraDoEducando } from '../EcraDoEducando';
import { useFez18 } from '../educandos';
import { Recado } from '../Recado';
import { Seccao } from '../Seccao';
import { LinhaDaMedicao } from './LinhaDaMedicao';
import { NovaMedicao, type Rascunho } from './NovaMedicao';
import { PorqueFechada } from './PorqueFechada';

/** A child's height and weight: how they went, and what the guardian adds to them. */
export function EEMedicoes() {
  const { t } = useI18n();
  const { atletaId = '', nome } = useParametros('ee-medicoes');
  const carga = useCarregar(['medicoes-do-educando', atletaId], ({ token }) => apiMedicoesEE(token, atletaId), {
    esquecer: true,
  });
  const fez18 = useFez18(atletaId);
  const [aberto, setAberto] = useState(false);
  const [data, mudarData] = useDiaProposto();
  const [escrito, setEscrito] = useState<Omit<Rascunho, 'data'>>({ tipo: 'altura', valor: '' });
  const rascunho = { ...escrito, data };
  const escrever = ({ data: nova, ...resto }: Rascunho) => {
    setEscrito(resto);
    // Holds the day on show: the child was measured on it, also if it is saved on the next.
    mudarData(nova);
  };

  const tentativa = useTentativa(!rascunho.valor);
  const guardar = useAcao(
    async ({ token }) => {
      const valor = lerMedida(rascunho.tipo, rascunho.valor);
      if (valor === null) return appAlert(t('eeMedicoes.valorInvalidoTitulo'), t('eeMedicoes.valorInvalidoTxt'));
      exigirQueChegou(rascunho.data);
      const medicao = { atletaId, tipo: rascunho.tipo, valor, medidoEm: rascunho.data.trim() };
      await carga.conferirSeFalhar(apiRegistarMedicaoEE(token, { ...medicao, client_op_id: tentativa.aEnviar() }));
      tentativa.acabar();
      setEscrito((atual) => ({ ...atual, valor: '' }));
      // Another day stays, for what else was measured on it; today's moves on by itself.
      if (rascunho.data === hoje()) mudarData(undefined);
      setAberto(false);
      await carga.recarregar();
    },
    {
      titulo: t('eeMedicoes.naoGuardarTitulo'),
      semMensagem: t('eeMedicoes.naoGuardarTxt'),
      semLogin: t('eeMedicoes.signIn'),
    },
  );
  usePerguntarAoSair(aberto && !!rascunho.valor && !guardar.aFazer);

  return (
    <EcraDoEducando
      title={t('eeMedicoes.title')}
      subtitle={nome && t('eeMedicoes.de', { nome })}
      carga={carga}
      erro={t('eeMedicoes.erroCarregar')}
      seRecusar={(recusa) => (
        <PorqueFechada atletaId={atletaId} nome={nome}>
          {recusa}
        </PorqueFechada>
      )}
      antes={
        <Recado icon="lock" cor={AZUL_VERDE}>
          {t('eeMedicoes.notaTxt')}
        </Recado>
      }
    >
      {({ medicoes }) => (
        <Pilha gap={12}>
          <Crescimento
            medicoes={medicoes}
            legendas={{ altura: t('eeMedicoes.alturaAtual'), peso: t('eeMedicoes.pesoAtual') }}
            titulos={{ altura: t('eeMedicoes.alturaTempo'), peso: t('eeMedicoes.pesoTempo') }}
            semCurva={t('eeMedicoes.semCurva')}
          />
          {fez18 && <Text letra="nota">{fez18}</Text>}
          {aberto && !fez18 && (
            <NovaMedicao
              rascunho={rascunho}
              escrever={escrever}
              guardar={guardar.fazer}
              aGuardar={guardar.aFazer}
              cancelar={() => {
                tentativa.acabar();
                setAberto(false);
              }}
            />
          )}
          {!aberto && !fez18 && (
            <SecondaryButton
              icon="plus"
              label={t('eeMedicoes.registarNova')}
              onPress={() => setAberto(true)}
              style={{ borderStyle: 'dashed', borderWidth: 1 }}
            />
          )}
          <Historico medicoes={medicoes} carga={carga} />
        </Pilha>
      )}
    </EcraDoEducando>
  );
}

function Historico({ medicoes, carga }: { medicoes: readonly MedicaoEE[]; carga: Recarga }) {
  const { t } = useI18n();
  return (
    <Seccao titulo={t('eeMedicoes.secaoHistorico')}>
      {medicoes.length ? (
        <Grupo>
          {medicoes.toReversed().map((medicao) => (
            <LinhaDaMedicao key={medicao.id} medicao={medicao} carga={carga} />
          ))}
        </Grupo>
      ) : (
        <Text letra="nota">{t('eeMedicoes.semMedicoes')}</Text>
      )}
    </Seccao>
  );
}
