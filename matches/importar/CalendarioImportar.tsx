import { useState } from 'react';
import type { JogoDoCalendario, PreVisualizacaoDoCalendario } from '@/data/api';
import {
  apiCalendarioImportar,
  apiCalendarioJogosDoClube,
  apiCalendarioPreVisualizarFicheiro,
  apiCalendarioPreVisualizarTexto,
} from '@/data/api/jogos';
import { escolherDocumento, largarDocumento } from '@/platform/documentos';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { useVoltarDaqui } from '@/shell/useVoltarDaqui';
import { appAlert, BackHeader, Espera, Mensagem, Screen } from '@/ui';
import { useRessalto } from '@/ui/useRessalto';
import { useMostrarNaFrente } from '../useMostrarNaFrente';
import { ConfirmarJogos, type EscolhaDeJogos } from './ConfirmarJogos';
import { EscolherCalendario } from './EscolherCalendario';
import { EscolherClube } from './EscolherClube';

type Passo =
  | { tipo: 'escolher' }
  | { tipo: 'clube'; leitura: PreVisualizacaoDoCalendario; clube: string | null }
  | { tipo: 'confirmar'; leitura: PreVisualizacaoDoCalendario; clube: string; jogos: JogoDoCalendario[] };

/** From an association's calendar to a team's games, in three steps that only go forward. The server does the reading. */
export function CalendarioImportar() {
  const { t } = useI18n();
  const { id = '' } = useParametros('calendario-importar');
  const voltar = useVoltarDaqui();
  const mostrarNaFrente = useMostrarNaFrente();
  const [passo, setPasso] = useState<Passo>({ tipo: 'escolher' });
  const { fazer, aFazer, erro } = useAcao(({ token }, pedir: (token: string) => Promise<void>) => pedir(token), {
    emLinha: true,
    semMensagem: t('calendarioImportar.somethingWrong'),
    semLogin: t('calendarioImportar.invalidSession'),
  });

  // After a step the second half of a double tap would choose a club, untick a game or create them all.
  const { aAssentar, assentar } = useRessalto();
  const avancar = (seguinte: Passo) => {
    assentar();
    setPasso(seguinte);
  };

  const receber = (leitura: PreVisualizacaoDoCalendario) =>
    avancar({ tipo: 'clube', leitura, clube: leitura.clube_sugerido });

  const lerTexto = (texto: string) => fazer((token) => apiCalendarioPreVisualizarTexto(token, id, texto).then(receber));

  const lerPdf = () =>
    fazer(async (token) => {
      const pdf = await escolherDocumento('pdf');
      if (pdf.tipo !== 'escolhido') return;
      receber(await apiCalendarioPreVisualizarFicheiro(token, id, pdf.uri, pdf.nome).finally(largarDocumento));
    });

  const escolherClube = (leitura: PreVisualizacaoDoCalendario, clube: string) =>
    fazer(async (token) => {
      setPasso({ tipo: 'clube', leitura, clube });
      const { jogos } = await apiCalendarioJogosDoClube(token, id, leitura.token, clube);
      avancar({ tipo: 'confirmar', leitura, clube, jogos });
    });

  const importar = (leitura: PreVisualizacaoDoCalendario, clube: string, escolha: EscolhaDeJogos) =>
    fazer(async (token) => {
      const { criados, atualizados } = await apiCalendarioImportar(token, id, leitura.token, clube, escolha);
      mostrarNaFrente();
      const feito = atualizados
        ? t('calendarioImportar.importedBodyWithUpdated', { criados, atualizados })
        : t('calendarioImportar.importedBody', { criados });
      appAlert(t('calendarioImportar.importedTitle'), feito, [
        { text: t('calendarioImportar.viewMatches'), onPress: voltar },
      ]);
    });

  return (
    // Each step scrolls by itself, so that a failure shows also from the end of a long list.
    <Screen scroll={false}>
      <BackHeader title={t('calendarioImportar.title')} />
      <Mensagem texto={erro} />
      {passo.tipo === 'escolher' && <EscolherCalendario ocupado={aFazer} lerPdf={lerPdf} lerTexto={lerTexto} />}
      {passo.tipo === 'clube' && (
        <EscolherClube
          leitura={passo.leitura}
          escolhido={passo.clube}
          ocupado={aFazer || aAssentar}
          escolher={(clube) => escolherClube(passo.leitura, clube)}
        />
      )}
      {passo.tipo === 'confirmar' && (
        <ConfirmarJogos
          jogos={passo.jogos}
          ocupado={aFazer || aAssentar}
          importar={(escolha) => importar(passo.leitura, passo.clube, escolha)}
        />
      )}
      {aFazer && <Espera pequena style={{ paddingTop: 12 }} />}
    </Screen>
  );
}
