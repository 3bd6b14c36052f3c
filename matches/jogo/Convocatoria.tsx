import { View } from 'react-native';
import { type Papel, podeConvocar } from '@/athletes';
import { PRODUTO } from '@/data/produto';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Aviso, Badge, Cartao, Escolha, Fila, Grupo, Label, Linha, Pilha, PrimaryButton, Text } from '@/ui';
import type { LinhaDoPlantel } from './plantel';
import type { Plantel } from './usePlantel';

const ROTULOS = { convocado: 'jogo.convocado', indisponivel: 'jogo.indisponivel', fora: 'jogo.foraEstado' } as const;
const ESTADOS = ['convocado', 'indisponivel', 'fora'] as const;
const COR_DA_RESPOSTA = {
  'jogo.respostaConfirmou': 'bom',
  'jogo.respostaNaoPode': 'danger',
  'jogo.respostaSem': undefined,
} as const;

/** Who is called up and what they answered; whoever may, changes it here. */
export function Convocatoria({ equipa, papel, plantel }: { equipa: number; papel: Papel; plantel: Plantel }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const convoca = podeConvocar(papel);
  const juntar = { label: t('equipa.teamFallback'), onPress: () => abrir('equipa', { id: String(equipa), name: '' }) };
  const [ajuda, ninguem] = PRODUTO.registoDeJogo
    ? (['jogo.convocatoriaAjudaPlantel', 'avaliacoes.noAthletes'] as const)
    : (['jogo.convocatoriaAjuda', 'jogo.semGuardaRedes'] as const);
  return (
    <Pilha>
      <Pilha gap={0}>
        <Label>{t('jogo.convocatoria')}</Label>
        <Text letra="nota">{t(convoca ? ajuda : 'pessoal.convocatoriaSoLeitura')}</Text>
      </Pilha>
      {convoca &&
        plantel.linhas.map((linha) => (
          <Cartao key={linha.id} testID="atleta" style={{ padding: 10 }}>
            {/* Name and answer are read as one, so that nobody hears an answer without whose it is. */}
            <Fila accessible>
              <Text letra="forte" style={{ flex: 1 }}>
                {linha.nome}
              </Text>
              <Resposta chave={linha.resposta} />
            </Fila>
            <Escolha
              forma="segmentos"
              suave={linha.estado !== 'convocado'}
              label={linha.nome}
              opcoes={ESTADOS.map((estado) => ({ value: estado, label: t(ROTULOS[estado]) }))}
              value={linha.estado}
              disabled={plantel.aGuardar}
              onChange={(estado) => plantel.convocar(linha.id, estado)}
            />
          </Cartao>
        ))}
      {!convoca && plantel.linhas.length > 0 && (
        <Grupo>
          {plantel.linhas.map(({ id, nome, estado, resposta }) => (
            <View key={id} accessible testID="atleta">
              <Linha simples title={nome} subtitle={t(ROTULOS[estado])} fim={<Resposta chave={resposta} />} />
            </View>
          ))}
        </Grupo>
      )}
      {plantel.linhas.length === 0 && <Aviso texto={t(ninguem)} botao={convoca ? juntar : undefined} />}
      {convoca && (
        <PrimaryButton
          label={t('jogo.guardarConvocatoria')}
          {...plantel.guardarConvocatoria}
          style={{ marginTop: 8 }}
        />
      )}
    </Pilha>
  );
}

function Resposta({ chave }: { chave: LinhaDoPlantel['resposta'] }) {
  const { t } = useI18n();
  return chave && <Badge tone="muted" cor={COR_DA_RESPOSTA[chave]} label={t(chave)} style={{ alignSelf: 'center' }} />;
}
