import type { MembroDoClube } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Input, Ligacao, Linha, Pilha, SecondaryButton, Separador, Text } from '@/ui';
import type { Cargo } from './cargos';

const CODIGO = { min: 4, max: 12 };

interface Props {
  cargo: Cargo;
  membros: readonly MembroDoClube[];
  /** Whether the viewer names and removes those who hold it. */
  gere: boolean;
  ocupado: boolean;
  codigo: string;
  escrever: (codigo: string) => void;
  nomear: (codigo: string) => void;
  retirar: (membro: MembroDoClube) => void;
}

export function BlocoDoCargo({ cargo, membros, gere, ocupado, codigo, escrever, nomear, retirar }: Props) {
  const { t } = useI18n();
  return (
    <Pilha role="group" aria-label={t(cargo.titulo)}>
      <Separador />
      <Pilha gap={2} style={{ marginTop: 4 }}>
        <Text role="heading" letra="forte" peso={800}>
          {t(cargo.titulo)}
        </Text>
        <Text letra="nota">{t(cargo.texto)}</Text>
      </Pilha>
      {membros.map((membro) => (
        <Linha
          key={membro.id}
          simples
          title={membro.nome || '—'}
          subtitle={membro.email}
          fim={
            gere && (
              <Ligacao
                label={t('subscricao.retirar')}
                de={membro.nome ?? ''}
                cor="textMuted"
                disabled={ocupado}
                onPress={() => retirar(membro)}
              />
            )
          }
        />
      ))}
      {gere && (
        <>
          <Input
            placeholder={t(cargo.campo)}
            aria-label={t(cargo.campo)}
            autoCapitalize="characters"
            autoCorrect={false}
            maxLength={CODIGO.max}
            value={codigo}
            onChangeText={(texto) => escrever(texto.toUpperCase())}
          />
          <SecondaryButton
            label={t(cargo.botao)}
            disabled={ocupado || codigo.trim().length < CODIGO.min}
            onPress={() => nomear(codigo.trim())}
          />
        </>
      )}
    </Pilha>
  );
}
