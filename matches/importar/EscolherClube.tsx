import type { PreVisualizacaoDoCalendario } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Icon, Lista, Pilha, Text, Toque } from '@/ui';
import { porPontos } from '@/ui/porPontos';
import { Pergunta } from './Pergunta';

interface Props {
  leitura: PreVisualizacaoDoCalendario;
  /** The club that stands out, though the coach still taps it to go on. */
  escolhido: string | null;
  ocupado: boolean;
  escolher: (clube: string) => void;
}

export function EscolherClube({ leitura, escolhido, ocupado, escolher }: Props) {
  const { t } = useI18n();
  const { total_jogos, competicao, escalao, epoca, avisos, clubes } = leitura;
  const prova = porPontos(competicao, escalao, epoca);
  return (
    <Lista
      data={Object.entries(clubes)}
      keyExtractor={([chave]) => chave}
      gap={8}
      topo={
        <Pilha gap={16}>
          <Cartao title={t('calendarioImportar.readMatches', { total: total_jogos })} gap={4}>
            {!!prova && <Text letra="nota">{prova}</Text>}
            {avisos.length > 0 && (
              <Text letra="nota" cor="accent">
                {t('calendarioImportar.unreadLines', { n: avisos.length })}
              </Text>
            )}
          </Cartao>
          <Pergunta texto={t('calendarioImportar.whichTeam')} ajuda={t('calendarioImportar.chooseClubHelp')} />
        </Pilha>
      }
      renderItem={({ item: [chave, nome] }) => {
        const este = chave === escolhido;
        return (
          <Toque role="radio" aria-checked={este} disabled={ocupado} onPress={() => escolher(chave)}>
            <Cartao tinta={este} cor={este ? 'accent' : undefined}>
              <Fila>
                <Text letra="forte" style={{ flex: 1 }}>
                  {nome}
                </Text>
                <Icon name="chevron-right" size={15} cor="textMuted" />
              </Fila>
            </Cartao>
          </Toque>
        );
      }}
    />
  );
}
