import { useI18n } from '@/shell/i18n';
import { useNavegar, useParametros } from '@/shell/navegar';
import { Aviso, BackHeader, Carregado, Espera, Pilha, Screen } from '@/ui';
import type { BancoDoJogo } from './criarBanco';
import { minutosRepetidos, registados } from './criarVista';
import { FaixaDoEnvio } from './FaixaDoEnvio';
import { duracaoDoJogo } from './fila';
import { JaRegistado } from './JaRegistado';
import { PedirDuracao } from './PedirDuracao';
import { temOnze } from './quadroDoJogo';
import { Registo } from './Registo';
import { useBanco } from './useBanco';
import { useBancoAberto } from './useBancoAberto';

/** What a coach holds on the touchline: clock, score and records, with or without network. */
export function Banco() {
  const { t } = useI18n();
  const { id = '' } = useParametros('banco');
  const carga = useBanco(id);
  return (
    <Screen scroll={false}>
      <BackHeader title={t('banco.titulo')} />
      <Carregado carga={carga}>{(banco) => <BancoAberto id={id} banco={banco} />}</Carregado>
    </Screen>
  );
}

function BancoAberto({ id, banco }: { id: string; banco: BancoDoJogo }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const vista = useBancoAberto(banco);
  const { ficha, relogio, fila, golo } = vista;

  if (!ficha) {
    if (vista.aCarregar) return <Espera />;
    const deNovo = { label: t('common.retry'), onPress: banco.carregar };
    // Whatever may pass by itself is told as what it means here: the match was never opened with a network.
    const recusa = vista.entrave?.tipo !== 'rede' && vista.entrave?.texto;
    return <Aviso tipo="falha" texto={recusa || t('banco.erroCarregar')} botao={deNovo} />;
  }
  const duracao = duracaoDoJogo(ficha, fila);
  const repetidos = minutosRepetidos(vista);
  const definir = { label: t('banco.definirOnze'), onPress: () => abrir('onze', { id }) };
  // The line-up is set on the server. Where that doesn't answer the match is recorded without it, and goes on so.
  const comecou = relogio.desde !== null || relogio.parouEm !== undefined || registados(vista).length > 0;
  const pedirOnze = !temOnze(ficha) && !comecou && vista.entrave === null;
  return (
    <>
      <Pilha style={{ flex: 1 }}>
        {pedirOnze ? (
          <Aviso icon="users" texto={t('banco.semOnze')} botao={definir} />
        ) : !duracao ? (
          <PedirDuracao banco={banco} />
        ) : (
          <Registo banco={banco} ficha={ficha} duracao={duracao} relogio={relogio} fila={fila} golo={golo} />
        )}
      </Pilha>
      {repetidos.length > 0 && <JaRegistado minutos={repetidos} />}
      <FaixaDoEnvio vista={vista} soGrave={repetidos.length > 0} />
    </>
  );
}
