import type { ReactNode } from 'react';
import type { EquipaNaVisao, JogoNaVisao } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Cartao, type Cor, Fila, Icon, Label, Ligacao, Pilha, Separador, Text, Toque } from '@/ui';
import { semPartir } from '@/ui/semPartir';
import { linhaDaSessao, linhaDoJogo, nomeDoTecnico } from './linhas';

/** A team in the overview: its games and sessions open from their lines. */
export function CartaoDaEquipa({ equipa }: { equipa: EquipaNaVisao }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { nome, adjuntos, proximo_jogo, ultimos_resultados, sessoes_semana } = equipa;
  const { jogos, jogos_presente, treinos, treinos_presente } = equipa.assiduidade;
  const jogo = (dados: JogoNaVisao, cor?: Cor) => (
    <Entrada
      key={dados.id}
      texto={semPartir(linhaDoJogo(dados))}
      cor={cor}
      onPress={() => abrir('jogo', { id: String(dados.id), papel: 'clube' })}
    />
  );

  return (
    <Cartao testID="equipa" gap={12} style={{ marginTop: 12 }}>
      <Pilha gap={2}>
        <Fila style={{ alignItems: 'baseline' }}>
          <Text role="heading" letra="cartao" style={{ flex: 1 }}>
            {nome}
          </Text>
          <Text letra="detalhe">{t('pessoal.nAtletas', { n: equipa.atletas })}</Text>
        </Fila>
        <Text letra="nota">{t('pessoal.treinador', { nome: nomeDoTecnico(equipa.treinador) })}</Text>
        {adjuntos.length > 0 && (
          <Text letra="nota">{t('pessoal.adjuntosLista', { nomes: adjuntos.map(nomeDoTecnico).join(', ') })}</Text>
        )}
      </Pilha>
      <Separador />
      <Bloco legenda={t('pessoal.proximoJogo')} vazio={!proximo_jogo && t('pessoal.semJogo')}>
        {proximo_jogo && jogo(proximo_jogo, 'accent')}
      </Bloco>
      <Bloco legenda={t('pessoal.ultimos')} vazio={!ultimos_resultados.length && t('pessoal.semResultados')}>
        {ultimos_resultados.map((resultado) => jogo(resultado))}
      </Bloco>
      <Bloco legenda={t('pessoal.assiduidade')} vazio={!jogos && !treinos && t('pessoal.semPresencas')}>
        {jogos > 0 && (
          <Text letra="nota" cor="text">
            {t('pessoal.assidJogos', { p: jogos_presente, n: jogos })}
          </Text>
        )}
        {treinos > 0 && (
          <Text letra="nota" cor="text">
            {t('pessoal.assidTreinos', { p: treinos_presente, n: treinos })}
          </Text>
        )}
      </Bloco>
      <Bloco legenda={t('pessoal.sessoesSemana')} vazio={!sessoes_semana.length && t('pessoal.semSessoesSemana')}>
        {sessoes_semana.map((sessao) => (
          <Entrada
            key={sessao.id}
            texto={linhaDaSessao(sessao)}
            onPress={() => abrir('sessao-equipa', { id: sessao.id })}
          />
        ))}
      </Bloco>
      <Ligacao
        label={t('pessoal.abrirEquipa')}
        de={nome}
        onPress={() => abrir('equipa', { id: String(equipa.id), name: nome })}
      />
    </Cartao>
  );
}

function Bloco({ legenda, vazio, children }: { legenda: string; vazio?: string | false; children: ReactNode }) {
  return (
    <Pilha gap={0}>
      <Label style={{ marginBottom: 2 }}>{legenda}</Label>
      {vazio ? <Text letra="nota">{vazio}</Text> : children}
    </Pilha>
  );
}

function Entrada({ texto, cor = 'text', onPress }: { texto: string; cor?: Cor; onPress: () => void }) {
  return (
    <Toque opacidade={0.7} onPress={onPress}>
      <Fila style={{ minHeight: 44, paddingVertical: 3 }}>
        <Text letra="nota" cor={cor} style={{ flex: 1 }}>
          {texto}
        </Text>
        <Icon name="chevron-right" size={15} cor="textMuted" />
      </Fila>
    </Toque>
  );
}
