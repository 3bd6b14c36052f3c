import { useState } from 'react';
import type { apiCalendarioImportar, JogoDoCalendario } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Icon, Lista, Pilha, PrimaryButton, Text, Toque } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { porPontos } from '@/ui/porPontos';
import { tituloDoJogo } from '../registos/nomes';
import { Pergunta } from './Pergunta';

export type EscolhaDeJogos = Parameters<typeof apiCalendarioImportar>[4];

interface Props {
  jogos: JogoDoCalendario[];
  ocupado: boolean;
  importar: (escolha: EscolhaDeJogos) => void;
}

/** Games of which the calendar has changed nothing since their import start unticked. */
export function ConfirmarJogos({ jogos, ocupado, importar }: Props) {
  const { t } = useI18n();
  const [excluidos, setExcluidos] = useState(() => jogos.filter((j) => j.ja_importado).map((j) => j.numero));
  const marcados = jogos.filter(({ numero }) => !excluidos.includes(numero));
  const aAtualizar = marcados.filter(({ ja_importado, antes }) => ja_importado || antes).length;
  const aMao = marcados.filter(({ ja_importado }) => ja_importado).map(({ numero }) => numero);
  const contas = { aCriar: marcados.length - aAtualizar, aAtualizar, total: jogos.length };
  const trocar = (numero: number) =>
    setExcluidos((antes) => (antes.includes(numero) ? antes.filter((n) => n !== numero) : [...antes, numero]));

  return (
    <Lista
      data={jogos}
      keyExtractor={({ numero }) => String(numero)}
      gap={8}
      topo={
        <Pergunta
          texto={t('calendarioImportar.confirmMatches')}
          ajuda={t(aAtualizar ? 'calendarioImportar.confirmHelpWithUpdated' : 'calendarioImportar.confirmHelp', contas)}
        />
      }
      renderItem={({ item }) => (
        <Encontro jogo={item} marcado={!excluidos.includes(item.numero)} ocupado={ocupado} trocar={trocar} />
      )}
      rodape={
        <PrimaryButton
          label={
            aAtualizar
              ? t('calendarioImportar.createAndUpdate', contas)
              : t('calendarioImportar.createMatches', { n: contas.aCriar })
          }
          disabled={ocupado}
          onPress={() => importar({ excluir: excluidos, a_mao: aMao })}
        />
      }
    />
  );
}

interface MudancasProps {
  jogo: JogoDoCalendario;
  antes: NonNullable<JogoDoCalendario['antes']>;
  marcado: boolean;
}

/** What an import changes of a game that is here already, like "10:30 → 16:00", or what stays of one left unticked. */
function Mudancas({ jogo, antes, marcado }: MudancasProps) {
  const { t } = useI18n();
  function de<T>(antigo: T | undefined, novo: T, escrever: (valor: T) => string) {
    if (antigo === undefined) return false;
    return marcado ? `${escrever(antigo)} → ${escrever(novo)}` : escrever(antigo);
  }
  const mudancas = porPontos(
    de(antes.data, jogo.data, diaMesAno),
    de(antes.hora, jogo.hora, (hora) => hora?.slice(0, 5) || t('calendarioImportar.noTime')),
    de(antes.em_casa, jogo.em_casa, (emCasa) => t(emCasa ? 'calendarioImportar.home' : 'calendarioImportar.away')),
    de(antes.recinto, jogo.recinto ?? null, (recinto) => recinto || t('calendarioImportar.noPlace')),
  );
  return (
    <Text letra="detalhe" cor={marcado ? 'aviso' : 'text'}>
      {marcado ? t('calendarioImportar.changes', { mudancas }) : t('calendarioImportar.stays', { valores: mudancas })}
    </Text>
  );
}

interface EncontroProps {
  jogo: JogoDoCalendario;
  marcado: boolean;
  ocupado: boolean;
  trocar: (numero: number) => void;
}

function Encontro({ jogo, marcado, ocupado, trocar }: EncontroProps) {
  const { t } = useI18n();
  const { numero, data, hora, jornada, ja_importado, antes } = jogo;
  return (
    <Toque role="checkbox" aria-checked={marcado} disabled={ocupado} onPress={() => trocar(numero)}>
      <Cartao style={[{ padding: 12 }, !marcado && { backgroundColor: 'transparent' }]}>
        <Fila gap={12}>
          <Icon name={marcado ? 'circle-check' : 'alert-triangle'} size={20} cor={marcado ? 'accent' : 'textMuted'} />
          <Pilha gap={2} style={{ flex: 1 }}>
            <Text letra="forte" cor={marcado ? 'text' : 'textMuted'}>
              {tituloDoJogo(jogo)}
            </Text>
            <Text letra="detalhe">
              {porPontos(
                diaMesAno(data),
                hora?.slice(0, 5),
                jornada != null && t('calendarioImportar.matchday', { n: jornada }),
                ja_importado && t('calendarioImportar.alreadyImported'),
              )}
            </Text>
            {antes && <Mudancas jogo={jogo} antes={antes} marcado={marcado} />}
          </Pilha>
        </Fila>
      </Cartao>
    </Toque>
  );
}
