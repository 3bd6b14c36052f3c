import { useState } from 'react';
import { type Papel, podeApagarJogo, podeOperar } from '@/athletes';
import { type DadosDoJogo, jaNaoExiste } from '@/data/api';
import { apiApagarJogo } from '@/data/api/jogos';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useVoltarDaqui } from '@/shell/useVoltarDaqui';
import { Cartao, confirmar, Espera, Fila, Ligacao, Pilha, Text } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { porPontos } from '@/ui/porPontos';
import { largarBanco } from '../banco/largarBancos';
import { porChegar } from '../registos/jogo';
import { tituloDoJogo } from '../registos/nomes';
import { useMostrarNaFrente } from '../useMostrarNaFrente';
import type { Aplicar } from './buscarJogo';
import { EditarJogo } from './EditarJogo';

/** Against whom, when and where, with the ways to change or delete the game. */
export function Cabecalho({ jogo, papel, aplicar }: { jogo: DadosDoJogo; papel: Papel; aplicar: Aplicar }) {
  const { t } = useI18n();
  const voltar = useVoltarDaqui();
  const mostrarNaFrente = useMostrarNaFrente();
  const [aEditar, setAEditar] = useState(false);
  const { id, data, hora, em_casa, jornada, recinto } = jogo;

  const apagar = useAcao(
    async ({ token }) => {
      await apiApagarJogo(token, id).catch((erro) => {
        // The game was deleted by an earlier try whose reply was lost.
        if (!jaNaoExiste(erro)) throw erro;
      });
      await largarBanco(id);
      mostrarNaFrente();
      voltar();
    },
    { titulo: t('jogo.naoEliminar'), semLogin: false },
  );
  const perguntar = () =>
    confirmar(
      t('jogo.eliminarJogo'),
      t(porChegar(jogo, new Date()) ? 'jogo.eliminarJogoBody' : 'jogo.eliminarJogado'),
      {
        label: t('common.delete'),
        onPress: apagar.fazer,
      },
    );

  return (
    <Cartao gap={12}>
      <Pilha gap={4}>
        <Text role="heading" letra="destaque">
          {tituloDoJogo(jogo)}
        </Text>
        <Text letra="nota">
          {porPontos(
            diaMesAno(data),
            hora?.slice(0, 5),
            t(em_casa ? 'jogo.casa' : 'jogo.foraLower'),
            jornada != null && t('jogo.jornada', { n: jornada }),
          )}
        </Text>
        {!!recinto && <Text letra="nota">{recinto}</Text>}
      </Pilha>
      {podeOperar(papel) &&
        (aEditar ? (
          <EditarJogo jogo={jogo} aplicar={aplicar} fechar={() => setAEditar(false)} />
        ) : (
          <Fila gap={24}>
            <Ligacao label={t('jogo.editar')} disabled={apagar.aFazer} onPress={() => setAEditar(true)} />
            {apagar.aFazer && <Espera pequena />}
            {podeApagarJogo(papel) && (
              <Ligacao
                noFim
                icon="trash"
                cor="danger"
                label={t('jogo.eliminar')}
                disabled={apagar.aFazer}
                onPress={perguntar}
              />
            )}
          </Fila>
        ))}
    </Cartao>
  );
}
