import type { DadosDoJogo } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Aviso, Cartao, Fila, Input, Label, Pilha, PrimaryButton, Text } from '@/ui';
import { soDigitos } from '../soDigitos';
import type { Plantel } from './usePlantel';

/** The score, home side first, and each called-up goalkeeper's minutes and goals conceded. */
export function Resultado({ jogo, plantel }: { jogo: DadosDoJogo; plantel: Plantel }) {
  const { t } = useI18n();
  const { marcador, marcar, mudar } = plantel;
  const editable = !plantel.aGuardar;
  const [casa, fora] = jogo.em_casa ? [t('jogo.nos'), jogo.adversario] : [jogo.adversario, t('jogo.nos')];
  const convocados = plantel.linhas.filter(({ estado }) => estado === 'convocado');

  return (
    <Pilha gap={16}>
      <Pilha gap={0}>
        <Label>{t('jogo.resultadoOpcional')}</Label>
        <Cartao style={{ paddingVertical: 12, paddingHorizontal: 6 }}>
          <Fila gap={4}>
            <Lado nome={casa} />
            <Numero nome={casa} value={marcador.casa} editable={editable} escrever={(casa) => marcar({ casa })} />
            <Text letra="titulo">–</Text>
            <Numero nome={fora} value={marcador.fora} editable={editable} escrever={(fora) => marcar({ fora })} />
            <Lado nome={fora} />
          </Fila>
        </Cartao>
      </Pilha>
      <Pilha>
        <Pilha gap={0}>
          <Label>{t('jogo.minutosPorGr')}</Label>
          <Text letra="nota">{t('jogo.minutosAjuda')}</Text>
        </Pilha>
        {convocados.length === 0 && <Aviso texto={t('jogo.ninguemConvocado')} />}
        {convocados.map(({ id, nome, minutos, sofridos }) => (
          <Cartao key={id} style={{ padding: 12 }}>
            <Fila quebra>
              <Text letra="forte" style={{ flexGrow: 1, flexBasis: 110 }}>
                {nome}
              </Text>
              <Fila gap={6}>
                <Numero
                  nome={`${nome}, ${t('jogo.min')}`}
                  digitos={3}
                  placeholder={t('jogo.min')}
                  value={minutos}
                  editable={editable}
                  escrever={(minutos) => mudar(id, { minutos })}
                />
                <Text letra="detalhe">{t('jogo.min')}</Text>
                <Numero
                  nome={`${nome}, ${t('jogo.sofridos')}`}
                  placeholder={t('jogo.golosPlaceholder')}
                  value={sofridos}
                  editable={editable}
                  escrever={(sofridos) => mudar(id, { sofridos })}
                />
                <Text letra="detalhe">{t('jogo.sofridos')}</Text>
              </Fila>
            </Fila>
          </Cartao>
        ))}
      </Pilha>
      <PrimaryButton label={t('common.save')} {...plantel.guardarResultado} />
    </Pilha>
  );
}

function Lado({ nome }: { nome: string }) {
  return (
    <Text letra="detalhe" cor="text" peso={600} centro numberOfLines={3} style={{ flex: 1 }}>
      {nome}
    </Text>
  );
}

interface NumeroProps {
  /** For the screen reader. */
  nome: string;
  digitos?: number;
  placeholder?: string;
  value: string;
  editable: boolean;
  escrever: (texto: string) => void;
}

function Numero({ nome, digitos = 2, placeholder = '–', escrever, ...campo }: NumeroProps) {
  return (
    <Input
      {...campo}
      aria-label={nome}
      placeholder={placeholder}
      keyboardType="number-pad"
      onChangeText={(texto) => escrever(soDigitos(texto, digitos))}
      style={{ width: 48, paddingHorizontal: 2, textAlign: 'center' }}
    />
  );
}
