import { useState } from 'react';
import type { JogoDoCalendario } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Icon, Lista, Pilha, PrimaryButton, Text, Toque } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { porPontos } from '@/ui/porPontos';
import { tituloDoJogo } from '../registos/nomes';
import { Pergunta } from './Pergunta';

interface Props {
  jogos: JogoDoCalendario[];
  ocupado: boolean;
  importar: (excluir: number[]) => void;
}

/** Games that were imported before start unticked: ticking one again updates it. */
export function ConfirmarJogos({ jogos, ocupado, importar }: Props) {
  const { t } = useI18n();
  const [excluidos, setExcluidos] = useState(() => jogos.filter((j) => j.ja_importado).map((j) => j.numero));
  const aCriar = jogos.length - excluidos.length;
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
          ajuda={t('calendarioImportar.confirmHelp', { aCriar, total: jogos.length })}
        />
      }
      renderItem={({ item }) => (
        <Encontro jogo={item} marcado={!excluidos.includes(item.numero)} ocupado={ocupado} trocar={trocar} />
      )}
      rodape={
        <PrimaryButton
          label={t('calendarioImportar.createMatches', { n: aCriar })}
          disabled={ocupado}
          onPress={() => importar(excluidos)}
        />
      }
    />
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
  const { numero, data, hora, jornada, ja_importado } = jogo;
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
          </Pilha>
        </Fila>
      </Cartao>
    </Toque>
  );
}
